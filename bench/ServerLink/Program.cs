using BenchmarkDotNet.Running;
using Solvane.ServerLink.Bench;

BenchmarkSwitcher.FromAssembly(typeof(RoundTripBench).Assembly).Run(args);
