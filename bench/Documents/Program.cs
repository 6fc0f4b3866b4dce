using BenchmarkDotNet.Running;
using Solvane.ClientCore.Bench;

BenchmarkRunner.Run<MoldsFileBench>(args: args);
