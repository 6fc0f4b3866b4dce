// The queue, the clock, the log and the loaded language exist once in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
