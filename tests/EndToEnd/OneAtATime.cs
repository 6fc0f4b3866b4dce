// The queue, the clock and the log exist once in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
