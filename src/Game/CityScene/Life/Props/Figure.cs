namespace Solvane.Game.CityScene;

/// <summary>Someone who can turn round. There are pictures from the front and from behind, and both can be mirrored.</summary>
public sealed class Figure : Component
{
    [Wired] private Sprite front = null!;
    [Wired] private Sprite back = null!;
    [Wired] private SpriteRenderer picture = null!;

    /// <summary>Degrees about the vertical, from the upper edge of the screen to the right.</summary>
    public float Facing
    {
        get;
        set
        {
            field = value;
            float round = ((value % 360) + 360) % 360;
            picture.Sprite = round is >= 90 and < 270 ? front : back;
            picture.Transform.LocalScale = picture.Transform.LocalScale with { X =
                MathF.Abs(picture.Transform.LocalScale.X) * (round is >= 90 and < 180 or >= 270 ? -1 : 1) };
        }
    }

    public void TurnTo(float end, float seconds) => Tween.To(() => Facing, value => Facing = value, end, seconds).BindTo(Object);
}
