namespace Plumefrolic;

/// <summary>Lists all existing managers, so that a test can start without any.</summary>
public static class Singletons
{
    static readonly List<Action> DeleteActions = [];

    internal static void Register(Action delete) => DeleteActions.Add(delete);

    public static void DeleteAll()
    {
        foreach (Action delete in DeleteActions) delete();
        DeleteActions.Clear();
    }
}
