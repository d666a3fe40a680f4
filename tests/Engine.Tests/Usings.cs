// One game lives in a process, so its tests run one after another.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
