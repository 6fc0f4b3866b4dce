/*
 * Runs this assembly's benchmarks with a gen 0 budget of 16 MiB, as the runtime reads 1000000 as
 * hexadecimal.
 */
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Running;
using Solvane.Documents.Bench;

// As the game itself runs.
Job job = Job.Default.WithEnvironmentVariable("DOTNET_GCGen0MaxBudget", "1000000");
BenchmarkRunner.Run(typeof(MoldsFileBench).Assembly, DefaultConfig.Instance.AddJob(job), args);
