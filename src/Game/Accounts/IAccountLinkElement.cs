namespace Solvane.Game.Accounts;

public delegate void LinkAccountDelegate(bool isLinked);

/// <summary>The row of one kind of account.</summary>
public interface IAccountLinkElement
{
    void Init(Player? player, SocialLinkType type);

    void ResetClickedState();

    SceneObject GetSceneObject();
}
