// One direction of a soft blur; two passes give a round one. Samples between pixels read two at once.
uniform vec4 _Step = vec4(0.0, 0.0, 0.0, 0.0);

void main()
{
    vec4 sum = texture(picture, uv) * 0.2270270270;
    sum += (texture(picture, uv + _Step.xy * 1.3846153846) + texture(picture, uv - _Step.xy * 1.3846153846)) * 0.3162162162;
    sum += (texture(picture, uv + _Step.xy * 3.2307692308) + texture(picture, uv - _Step.xy * 3.2307692308)) * 0.0702702703;
    pixel = sum * tint;
}
