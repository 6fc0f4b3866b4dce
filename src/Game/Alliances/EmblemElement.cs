/*
 * Draws one emblem as a cell for EmblemChoice and reports a click with its number through the
 * callback from Init, which must therefore run before the first click.
 */
namespace Solvane.Game.Alliances;

/// <summary>An emblem that can be chosen for an alliance.</summary>
public sealed class EmblemElement : Component
{
    [Wired] private Image emblem = null!;
    [Wired] private SceneObject selectedCorners = null!;
    [Wired] private SceneObject currentEmblemTick = null!;

    private Action<int> choose = null!;

    public int Index { get; private set; }

    /// <summary>
    /// The corners themselves hold the state, so there is no separate flag to keep in step.
    /// </summary>
    public bool IsSelected
    {
        get => selectedCorners.ActiveSelf;
        set => selectedCorners.SetActive(value);
    }

    public void Init(int index, bool isCurrent, Action<int> onChosen)
    {
        (Index, choose) = (index, onChosen);
        currentEmblemTick.SetActive(isCurrent);
        SpriteResourceUtils.SetAllianceEmblemSprite(index, emblem);
    }

    private void OnClick() => choose(Index);
}
