// Picture times tint, with hue, saturation and value of each corner.
vec3 shiftHue(vec3 colour, float turn)
{
    vec4 k = vec4(0.0, -1.0 / 3.0, 2.0 / 3.0, -1.0);
    vec4 p = mix(vec4(colour.bg, k.wz), vec4(colour.gb, k.xy), step(colour.b, colour.g));
    vec4 q = mix(vec4(p.xyw, colour.r), vec4(colour.r, p.yzx), step(p.x, colour.r));
    float span = q.x - min(q.w, q.y);
    float hue = abs(q.z + (q.w - q.y) / (6.0 * span + 1.0e-7)) + turn;
    vec3 ramp = clamp(abs(fract(vec3(hue) + vec3(1.0, 2.0 / 3.0, 1.0 / 3.0)) * 6.0 - 3.0) - 1.0, 0.0, 1.0);
    return mix(vec3(q.x), q.x * ramp, span / (q.x + 1.0e-7));
}

void main()
{
    vec4 colour = texture(picture, uv);
    colour.rgb = shiftHue(colour.rgb, effect.z / 360.0);
    colour.rgb = mix(vec3(dot(colour.rgb, vec3(0.299, 0.587, 0.114))), colour.rgb, effect.x) * effect.y;
    pixel = colour * tint;
}
