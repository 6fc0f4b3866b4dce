// Draws the edges of the picture towards the tint. Power 0 leaves the picture, 6 leaves little of it.
uniform float _VignettePower = 5.0;
uniform float _VignetteRolloff = 0.6;

void main()
{
    vec4 colour = texture(picture, uv);
    float distance = length(uv - 0.5) * 1.4142136;
    float edge = smoothstep(1.0 - _VignetteRolloff, 1.0, distance) * _VignettePower / 6.0;
    pixel = vec4(mix(colour.rgb, tint.rgb, clamp(edge, 0.0, 1.0) * tint.a), colour.a);
}
