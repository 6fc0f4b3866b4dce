// Turns the hues of the four quarters of the brightness range separately. Shifts go from 0 to 255 for a whole turn.
uniform float _HueShift1 = 0.0;
uniform float _HueShift2 = 0.0;
uniform float _HueShift3 = 0.0;
uniform float _HueShift4 = 0.0;

vec3 turnHue(vec3 colour, float turn)
{
    // A rotation about the grey axis.
    vec3 grey = vec3(0.57735027);
    float cosine = cos(turn);
    return colour * cosine + cross(grey, colour) * sin(turn) + grey * dot(grey, colour) * (1.0 - cosine);
}

void main()
{
    vec4 colour = texture(picture, uv);
    float light = max(colour.r, max(colour.g, colour.b)) / max(colour.a, 0.001);
    float shift = light < 0.25 ? _HueShift1 : light < 0.5 ? _HueShift2 : light < 0.75 ? _HueShift3 : _HueShift4;
    pixel = vec4(clamp(turnHue(colour.rgb, shift * 6.2831853 / 255.0), 0.0, colour.a), colour.a) * tint;
}
