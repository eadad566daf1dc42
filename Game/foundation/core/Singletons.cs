namespace Plumefrolic;

/// <summary>Lists all existing managers, so that a test can start without any.</summary>
public static class Singletons
{
    static readonly List<Action> Deletions = [];

    internal static void Register(Action delete) => Deletions.Add(delete);

    public static void DeleteAll()
    {
        foreach (Action delete in Deletions) delete();
        Deletions.Clear();
    }
}
