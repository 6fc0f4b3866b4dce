namespace Solvane.ClientCore.Data;

public partial class UpgradeTimer : GameTimer;
