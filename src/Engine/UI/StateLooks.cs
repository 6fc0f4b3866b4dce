namespace Solvane.Engine;

/// <summary>What a control looks like in each state. Colours tint its target, sprites stand in for the target's.</summary>
public sealed class StateLooks
{
    [Wired] public Colour Normal { get; set; } = Colour.White;

    [Wired] public Colour Hover { get; set; } = Colour.White;

    [Wired] public Colour Pressed { get; set; } = Colour.White;

    [Wired] public Colour Selected { get; set; } = Colour.White;

    [Wired] public Colour Disabled { get; set; } = Colour.White;

    [Wired] public Colour Refusing { get; set; } = Colour.White;

    /// <summary>The colour of texts on the control while it is switched off. Clear leaves all its content as it is.</summary>
    [Wired] public Colour DisabledText { get; set; } = Colour.FromBytes(0x8F, 0xA0, 0xB4);

    [Wired] public Sprite? HoverSprite { get; set; }

    [Wired] public Sprite? PressedSprite { get; set; }

    [Wired] public Sprite? SelectedSprite { get; set; }

    [Wired] public Sprite? DisabledSprite { get; set; }

    [Wired] public Sprite? RefusingSprite { get; set; }

    /// <summary>Seconds from one tint to the next.</summary>
    [Wired] public float Fade { get; set; } = 0.1f;

    internal (Colour Tint, Sprite? Sprite) Of(ControlState state) => state switch
    {
        ControlState.Disabled => (Disabled, DisabledSprite),
        ControlState.Refusing => (Refusing, RefusingSprite),
        ControlState.Pressed => (Pressed, PressedSprite),
        ControlState.Hover => (Hover, HoverSprite),
        ControlState.Selected => (Selected, SelectedSprite),
        _ => (Normal, null),
    };
}
