/*
 * Runs the queue benchmark with BenchmarkDotNet's own command line switches.
 */
using BenchmarkDotNet.Running;
using Solvane.ClientFramework.Bench;

BenchmarkRunner.Run<MessageQueueBench>(args: args);
