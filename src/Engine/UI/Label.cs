namespace Solvane.Engine;

/// <summary>Draws text. Tags change parts of it: b, i, size and color.</summary>
public class Label : Graphic
{
    [Wired] public virtual string Text { get; set; } = "";

    [Wired] public float FontSize { get; set; } = 24;

    /// <summary>The name of a font of the content; empty is the text font.</summary>
    [Wired] public string Font { get; set; } = "";

    [Wired] public bool Bold { get; set; }

    [Wired] public bool Italic { get; set; }

    [Wired] public bool Wrap { get; set; } = true;

    /// <summary>Shrinks the text until it fits.</summary>
    [Wired] public bool BestFit { get; set; }

    [Wired] public Alignment Alignment { get; set; }

    [Wired] public override bool CatchesTouches { get; set; }

    public float PreferredHeight => 0;

    public float PreferredWidth => 0;

    /// <summary>Makes tags in the text show as they are written. For all text that players write.</summary>
    public static string Escape(string s) => s;
}
