namespace Solvane.ClientCore.Data;

public partial class MissionTimer : GameTimer;
