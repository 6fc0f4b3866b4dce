using System.Runtime.CompilerServices;

namespace Solvane.ClientCore.UI;

public static class ActivityQueueExtensions
{
    private static readonly ConditionalWeakTable<CorePlayerController, ActivityQueue> queues = [];

    extension(CorePlayerController controller)
    {
        /// <summary>
        /// Windows that wait until the player has closed all others. It follows the window stack while a player is attached.
        /// </summary>
        public ActivityQueue ActivityQueue => queues.GetOrCreateValue(controller);
    }
}
