namespace Plumefrolic;

/// <summary>Knows every manager that was made, so that a test can begin with none.</summary>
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
