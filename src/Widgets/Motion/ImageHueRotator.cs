/*
 * Gives its graphic a new material and feeds four moving hues into that material's shader as time
 * passes.
 */
namespace Solvane.Widgets;

/// <summary>Lets the colours of an image wander, its dark and its light parts each in their own way.</summary>
public sealed class ImageHueRotator : Component
{
    private const float StepSeconds = 0.01f;

    private static readonly string[] settings = ["_HueShift1", "_HueShift2", "_HueShift3", "_HueShift4"];

    /// <summary>
    /// Matched to settings by index, so both arrays need the same length.
    /// </summary>
    private readonly AnimatedHue[] hues = [new(HueDirection.Up), new(HueDirection.Down), new(HueDirection.Up), new(HueDirection.Down)];
    private Material material = null!;
    private float sinceLastStep;

    protected override void HandleCreated()
    {
        material = new Material(Shader.Find("HueZones")!);
        Object.Get<Graphic>()!.Material = material;
    }

    protected override void HandleFrame()
    {
        // Keeps the pace independent of the frame rate: 0.035 seconds make three steps and carry
        // about 0.005 over.
        for (sinceLastStep += Clock.Delta; sinceLastStep >= StepSeconds; sinceLastStep -= StepSeconds)
        {
            for (int i = 0; i < hues.Length; i++)
                material.SetFloat(settings[i], hues[i].Animate());
        }
    }
}
