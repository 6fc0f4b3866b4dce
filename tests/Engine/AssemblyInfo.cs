// The engine exists once in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
