namespace Solvane.Game.Gallery;

/// <summary>A city on the map of a <see cref="GalleryTerrain"/>: it shrinks when it leaves, and grows where it arrives.</summary>
public sealed class GalleryTerrainCity : WorldMapCityPoolable
{
    private const float Seconds = 0.4f;

    public override bool TeleportIn()
    {
        Vector3 size = Transform.LocalScale;
        Transform.LocalScale = Vector3.Zero;
        Transform.ScaleTo(size, Seconds);
        return true;
    }

    public override bool BeginTeleport()
    {
        Transform.PunchScale(new Vector3(0.2f), Seconds, 4, 0.5f);
        return true;
    }

    public override bool TeleportOut()
    {
        Vector3 size = Transform.LocalScale;
        Transform.ScaleTo(Vector3.Zero, Seconds).OnComplete(() =>
        {
            FireTeleportCompleted();
            Transform.LocalScale = size;
        });
        return true;
    }
}
