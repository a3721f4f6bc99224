// There is one running game in a process, so the tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
