// The game lives in process-wide managers, as in the program itself, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
