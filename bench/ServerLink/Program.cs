/*
 * Chooses a run by the shape of the arguments: crowd with two numbers, people with one, and
 * anything else goes to BenchmarkDotNet.
 */
using System.Globalization;
using BenchmarkDotNet.Running;
using Solvane.ServerLink.Bench;

if (args is ["crowd", var players, var seconds])
    await Crowd.RunAsync(int.Parse(players, CultureInfo.InvariantCulture), int.Parse(seconds, CultureInfo.InvariantCulture));
else if (args is ["people", var count])
    await Neighbourhood.RunAsync(int.Parse(count, CultureInfo.InvariantCulture));
else
    BenchmarkSwitcher.FromAssembly(typeof(RoundTripBench).Assembly).Run(args);
