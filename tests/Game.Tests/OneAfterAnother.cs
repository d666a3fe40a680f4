// One game lives in a process, so its tests cannot run side by side.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCollectionOrderer("Engine.Tests.ByName", "Tolvanor.Game.Tests")]
