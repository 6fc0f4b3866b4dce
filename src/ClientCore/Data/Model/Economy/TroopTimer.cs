namespace Solvane.ClientCore.Data;

public partial class TroopTimer : GameTimer;
