#version 300 es
// Weight plates on a bar, close by, while light passes over them. `turn` runs from 0 to 1 and meets itself there.
precision highp float;

uniform vec2 size;
uniform float turn;
out vec4 colour;

const float TAU = 6.2831853;
const vec3 green = vec3(0.05, 0.8, 0.54);

struct Hit {
  float distance;
  int material;
};

const int RUBBER = 0;
const int STEEL = 1;
const int PAINT = 2;

float box(vec2 p, vec2 middle, vec2 halfSize, float radius) {
  vec2 q = abs(p - middle) - halfSize + radius;
  return length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) - radius;
}

Hit nearer(Hit a, Hit b) {
  if (a.distance < b.distance) return a;
  return b;
}

// A plate's cut from its axis outwards: hub, web and rim. x is the way from the axis, y along it.
Hit plate(vec2 p, float radius, float front, float depth) {
  float middle = front - depth;
  float rim = box(p, vec2(radius * 0.93, middle), vec2(radius * 0.07, depth), 0.016);
  float web = box(p, vec2(radius * 0.5, middle), vec2(radius * 0.48, depth * 0.62), 0.01);
  float hub = box(p, vec2(0.13, middle), vec2(0.13, depth * 1.02), 0.012);
  return nearer(Hit(min(rim, web), RUBBER), Hit(hub, STEEL));
}

Hit scene(vec3 p) {
  vec2 q = vec2(length(p.xy), p.z);
  Hit hit = plate(q, 1.0, 0.0, 0.085);
  hit = nearer(hit, plate(q, 1.0, -0.185, 0.085));
  hit = nearer(hit, plate(q, 0.74, 0.13, 0.06));
  hit = nearer(hit, plate(q, 0.52, 0.235, 0.048));
  // The sleeve with its grooves, and the collar that holds the plates.
  float groove = 0.006 * smoothstep(0.6, 1.0, cos(q.y * 90.0));
  hit = nearer(hit, Hit(box(q, vec2(0.0, 0.4), vec2(0.085 - groove, 0.62), 0.012), STEEL));
  return nearer(hit, Hit(box(q, vec2(0.08, 0.33), vec2(0.07, 0.06), 0.014), STEEL));
}

vec3 normalAt(vec3 p) {
  vec2 e = vec2(0.0006, -0.0006);
  return normalize(e.xyy * scene(p + e.xyy).distance + e.yyx * scene(p + e.yyx).distance +
                   e.yxy * scene(p + e.yxy).distance + e.xxx * scene(p + e.xxx).distance);
}

// The studio: two strips of light that circle the bar, a cool one from above and a faint horizon.
vec3 studio(vec3 d, float blur) {
  float around = atan(d.y, d.x) - turn * TAU * 0.5;
  float strips = pow(abs(cos(around)), mix(60.0, 5.0, blur));
  float reach = smoothstep(-0.25, 0.25, d.z) * smoothstep(0.9, 0.6, d.z);
  vec3 light = vec3(0.5, 0.76, 1.0) * strips * reach * mix(2.4, 0.75, blur);
  light += vec3(0.36, 0.55, 0.95) * smoothstep(mix(0.75, 0.2, blur), 1.0, d.y) * 0.3;
  light += green * smoothstep(mix(0.7, 0.1, blur), 1.0, -d.x) * 0.3;
  return light + vec3(0.012, 0.016, 0.028);
}

// Turned surfaces smear a reflection across the marks that the tool left, so that light stands on them like a fan.
vec3 turned(vec3 ray, vec3 n, vec3 across, float spread, float blur) {
  vec3 sum = vec3(0.0);
  for (int i = -5; i <= 5; i++) {
    sum += studio(reflect(ray, normalize(n + across * float(i) * spread * 0.2)), blur);
  }
  return sum / 11.0;
}

vec3 shade(vec3 p, vec3 ray, Hit hit) {
  vec3 n = normalAt(p);
  vec3 across = cross(n, normalize(vec3(-p.y, p.x, 0.0)));
  float edge = pow(1.0 - max(dot(n, -ray), 0.0), 5.0);
  if (hit.material == STEEL) return turned(ray, n, across, 0.45, 0.2) * vec3(0.75, 0.82, 0.95);

  vec3 diffuse = studio(n, 1.0);
  vec3 rubber = diffuse * vec3(0.02, 0.026, 0.042) + turned(ray, n, across, 0.6, 0.35) * (0.17 + 0.5 * edge);
  float stripe = smoothstep(0.007, 0.004, abs(length(p.xy) - 0.8)) * step(abs(p.z + 0.034), 0.04);
  return mix(rubber, green * (diffuse + rubber * 3.0 + 0.06), stripe);
}

float shadowOf(vec3 p, vec3 n) {
  float open = 1.0;
  for (int i = 1; i <= 4; i++) {
    float far = 0.035 * float(i);
    open -= max(0.0, far - scene(p + n * far).distance) * 3.2 / float(i);
  }
  return clamp(open, 0.0, 1.0);
}

vec3 picture(vec2 at) {
  float sway = sin(turn * TAU);
  vec3 eye = vec3(-1.35 + 0.05 * sway, 0.55 + 0.04 * cos(turn * TAU), 2.15);
  vec3 target = vec3(-0.1, -0.5, 0.0);
  vec3 ahead = normalize(target - eye);
  vec3 right = normalize(cross(ahead, vec3(0.12, 1.0, 0.0)));
  vec3 ray = normalize(ahead * 3.15 + right * at.x + cross(right, ahead) * at.y);

  float way = 0.6;
  Hit hit;
  for (int i = 0; i < 110; i++) {
    hit = scene(eye + ray * way);
    if (hit.distance < 0.0004 * way || way > 6.0) break;
    way += hit.distance * 0.95;
  }
  vec3 night = mix(vec3(0.008, 0.011, 0.02), vec3(0.02, 0.028, 0.048), smoothstep(-1.0, 1.0, at.y));
  if (way > 6.0) return night;
  vec3 p = eye + ray * way;
  return mix(shade(p, ray, hit) * shadowOf(p, normalAt(p)), night, smoothstep(2.2, 4.2, way));
}

void main() {
  vec2 at = (gl_FragCoord.xy * 2.0 - size) / size.y;
  vec3 light = picture(at) * (0.9 - 0.35 * dot(at, at));
  colour = vec4(pow(light / (1.0 + light * 0.6), vec3(1.0 / 2.2)), 1.0);
}
