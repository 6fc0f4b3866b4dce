namespace Solvane.ClientCore.Data;

public partial class PowerBuffer;
