/*
 * Runs the benchmarks chosen by the arguments, or all without any.
 */
using BenchmarkDotNet.Running;
using Solvane.Windows.Bench;

BenchmarkSwitcher.FromAssembly(typeof(WindowBench).Assembly).Run(args.Length > 0 ? args : ["--filter", "*"]);
