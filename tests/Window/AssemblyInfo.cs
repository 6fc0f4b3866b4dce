// Windows that open side by side slow each other down until they miss their time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
