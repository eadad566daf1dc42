// As in the program itself, the game's managers are shared by the whole process, so tests can't run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
