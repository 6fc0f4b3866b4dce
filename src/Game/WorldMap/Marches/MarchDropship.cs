namespace Solvane.Game.WorldMap;

/// <summary>The troops of a march, on their way, in the colours of their side.</summary>
public class MarchDropship : Component
{
    private const float GlowOpacity = 0.4f;
    private const float LandingSeconds = 0.25f;
    private const int DepartureSeconds = 3;

    [Wired] private Transform visual = null!;
    [Wired] protected SpriteRenderer ship = null!;

    // What lies on the ground below.
    [Wired] private SpriteRenderer frame = null!;
    [Wired] private SpriteRenderer inner = null!;
    [Wired] private SpriteRenderer outer = null!;

    // Whose it is, among friends.
    [Wired] private SpriteRenderer ownerIcon = null!;
    [Wired] private SceneObject ownerOutline = null!;

    [Wired] private AudioSource audioSource = null!;
    [Wired] private AudioClip dropshipSound = null!;
    [Wired] private AudioClip truckSound = null!;

    private March? march;
    private MarchMesh? marchMesh;
    private AssignedCarrier? carrier;
    private MarchStage lastStage;
    private PlayerAlignmentType? shownAlignment;

    /// <param name="shown">The march.</param>
    /// <param name="way">It moves from the place of this one to that of its destination.</param>
    public virtual void Init(March shown, MarchMesh way)
    {
        (march, marchMesh, lastStage) = (shown, way, shown.Stage);
        carrier = shown.carriers.At(0);
        UpdateTexture();
        audioSource.Clip = shown.Intent is MarchIntent.Prisoner or MarchIntent.Build ? truckSound : dropshipSound;
        Move();
        // What has been on its way for a while is only seen now.
        if (TimerManager.GetServerTimeSeconds() - shown.StageStartTime < DepartureSeconds)
            PlayStage();
    }

    /// <summary>Turns the picture to where the march goes.</summary>
    public void UpdateTexture()
    {
        if (march == null || marchMesh.IsGone())
            return;
        (Vector3 from, Vector3 to) = (marchMesh.Transform.Position, marchMesh.destination.Position);
        // From before, the pictures show what goes to the left; from behind, what goes to the right.
        bool isForward = to.Z < from.Z;
        visual.LocalScale = new Vector3(isForward == to.X < from.X ? 1 : -1, 1, 1);
        ShowShips(march, isForward);
    }

    public void UpdateAlignment(Player owner)
    {
        PlayerAlignmentType alignment = Player.GetCurrentPlayer()?.GetAlignmentWith(owner) ?? PlayerAlignmentType.Enemy;
        if (shownAlignment == alignment)
            return;
        shownAlignment = alignment;
        MarchResources pictures = ResourceManager.GetMarchResources();
        bool isOwn = owner.IsCurrentPlayer();
        (frame.Colour, inner.Colour, outer.Colour, ownerIcon.Sprite) = alignment switch
        {
            PlayerAlignmentType.Friendly => (ColorUtils.dropshipFrameFriendlyColor, ColorUtils.dropshipInnerFriendlyColor,
                ColorUtils.dropshipOuterFriendlyColor, isOwn ? pictures.worldIconCity : pictures.worldIconAlliance),
            PlayerAlignmentType.NonAggression => (ColorUtils.dropshipFrameNAPColor, ColorUtils.dropshipInnerNAPColor,
                ColorUtils.dropshipOuterNAPColor, pictures.worldIconNAP),
            _ => (ColorUtils.dropshipFrameEnemyColor, ColorUtils.dropshipInnerEnemyColor, ColorUtils.dropshipOuterEnemyColor, null),
        };
        outer.Colour = outer.Colour.WithAlpha(GlowOpacity);
        ownerOutline.SetActive(isOwn);
    }

    /// <summary>Its march has ended, and only the picture is still seen to go.</summary>
    public void Land()
    {
        Transform.ScaleTo(0, LandingSeconds).Eased(Ease.InQuad);
        SceneObject.Destroy(Object, LandingSeconds);
    }

    /// <param name="shown">The march.</param>
    /// <param name="isForward">It comes towards the viewer.</param>
    protected virtual void ShowShips(March shown, bool isForward) => ship.Sprite = shown.Intent switch
    {
        MarchIntent.Build => SpriteResourceUtils.GetCarrierSprite(CarrierType.Build, 1, isForward),
        MarchIntent.Prisoner => SpriteResourceUtils.GetCarrierSprite(CarrierType.Peace, 1, isForward),
        _ => SpriteResourceUtils.GetCarrierSprite(EnumUtils.GetCarrierType(carrier?.carrierSubtype), carrier?.carrierLevel ?? 1, isForward),
    };

    protected override void HandleFrame()
    {
        if (march == null || marchMesh.IsGone())
            return;
        Move();
        if (lastStage == march.Stage)
            return;
        lastStage = march.Stage;
        PlayStage();
    }

    /// <summary>The engines are heard when it sets out, and when it turns home.</summary>
    private void PlayStage()
    {
        if (lastStage is MarchStage.Marching or MarchStage.Returning)
            audioSource.Play();
        else
            audioSource.Stop();
    }

    private void Move() => Transform.Position = Vector3.Lerp(
        marchMesh!.Transform.Position, marchMesh.destination.Position, march!.Stage == MarchStage.Interacting ? 1 : march.GetProgress());
}
