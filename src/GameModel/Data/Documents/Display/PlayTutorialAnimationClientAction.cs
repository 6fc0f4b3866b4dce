/*
 * Client action for "play_animation" and "play_tutorial_animation", naming the animation.
 */
namespace Solvane.GameModel.Data;

[Document("client_action", Client = true)]
public partial class PlayTutorialAnimationClientAction : ClientActionClient
{
    [Key] public string? animation_name;
}
