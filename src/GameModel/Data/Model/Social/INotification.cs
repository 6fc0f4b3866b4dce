namespace Solvane.GameModel.Data;

public interface INotification
{
    /// <summary>The server second at which it was sent.</summary>
    long GetSentTime();
}
