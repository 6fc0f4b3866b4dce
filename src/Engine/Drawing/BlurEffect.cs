namespace Solvane.Engine;

/// <summary>Softens the picture of the camera on the same object.</summary>
public sealed class BlurEffect : ImageEffect
{
    private Material? material;

    /// <summary>Each round blurs the last one's result again.</summary>
    [Wired] public int Rounds { get; set; } = 3;

    /// <summary>How far the blur reaches in one round, in pixels of the target.</summary>
    [Wired] public float Radius { get; set; } = 1;

    protected override void Apply(Texture source, RenderTarget target)
    {
        material ??= new Material(Shader.Find("Blur")!);
        var half = Painter.Targets.Borrow(target.Width, target.Height);
        var whole = Painter.Targets.Borrow(target.Width, target.Height);
        for (var round = 0; round < Rounds; round++)
        {
            Pass(round == 0 ? source : whole.Picture, half, new Vector2(Radius / target.Width, 0));
            Pass(half.Picture, round == Rounds - 1 ? target : whole, new Vector2(0, Radius / target.Height));
        }
        if (Rounds <= 0)
            target.Fill(source);
        Painter.Targets.Return(half);
        Painter.Targets.Return(whole);
    }

    private void Pass(Texture from, RenderTarget to, Vector2 step)
    {
        material!.SetColour("_Step", new Colour(step.X, step.Y, 0, 0));
        to.Fill(from, material);
    }
}
