using BenchmarkDotNet.Running;
using Solvane.ServerLink.Bench;

BenchmarkRunner.Run<RoundTripBench>(args: args);
