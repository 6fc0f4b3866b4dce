// Turns the blue lights alone, so that those of another side glow in its colour while walls and windows keep theirs.
const float blue = 0.54;
const float reach = 0.12;

vec3 toHsv(vec3 colour)
{
    vec4 k = vec4(0.0, -1.0 / 3.0, 2.0 / 3.0, -1.0);
    vec4 p = mix(vec4(colour.bg, k.wz), vec4(colour.gb, k.xy), step(colour.b, colour.g));
    vec4 q = mix(vec4(p.xyw, colour.r), vec4(colour.r, p.yzx), step(p.x, colour.r));
    float span = q.x - min(q.w, q.y);
    return vec3(abs(q.z + (q.w - q.y) / (6.0 * span + 1.0e-7)), span / (q.x + 1.0e-7), q.x);
}

void main()
{
    vec4 colour = texture(picture, uv);
    vec3 hsv = toHsv(colour.rgb / max(colour.a, 0.001));
    // Shaded walls are bluish too, but pale.
    float light = smoothstep(reach, 0.4 * reach, abs(hsv.x - blue)) * smoothstep(0.16, 0.34, hsv.y);
    vec3 ramp = clamp(abs(fract(vec3(hsv.x + effect.z / 360.0) + vec3(1.0, 2.0 / 3.0, 1.0 / 3.0)) * 6.0 - 3.0) - 1.0, 0.0, 1.0);
    vec3 turned = hsv.z * mix(vec3(1.0), ramp, min(1.0, hsv.y * 1.25)) * colour.a;
    pixel = vec4(mix(colour.rgb, turned, light), colour.a) * tint;
}
