namespace Solvane.LocalServer;

public static class Program
{
    public static int Main() => 0;
}
