namespace Solvane.ClientCore.Session;

public static class GameClientExtensions
{
    extension(GameClient)
    {
        /// <summary>Calls at once when there is a manager, else once when it is published.</summary>
        public static void OnManagerInit(Action<GameManager> callback) => GameManager.Ready.Run(callback);
    }
}
