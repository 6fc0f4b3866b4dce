using BenchmarkDotNet.Running;
using Solvane.Windows.Bench;

BenchmarkRunner.Run<WindowBench>(args: args);
