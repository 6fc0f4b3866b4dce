namespace Solvane.ClientCore.Data;

public partial class DroneTimer : GameTimer;
