uniform float _Bri = 1.0;

void main()
{
    vec4 colour = texture(picture, uv) * tint;
    pixel = vec4(colour.rgb * _Bri, colour.a);
}
