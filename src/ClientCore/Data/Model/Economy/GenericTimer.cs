namespace Solvane.ClientCore.Data;

public partial class GenericTimer : GameTimer;
