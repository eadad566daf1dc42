namespace Plumefrolic;

/// <summary>Lists the objects that survive scene changes, so that they can be removed after the first tutorial.</summary>
public static class DontDestroyOnLoadManager
{
    static readonly List<SceneObject> listed = [];

    static List<SceneObject> dontDestroyObjectList
    {
        get
        {
            listed.RemoveAll(static kept => kept.Destroyed);
            return listed;
        }
    }

    public static int Count => dontDestroyObjectList.Count;

    public static void DontDestroyOnLoad(SceneObject kept)
    {
        kept.KeepAcrossScenes();
        if (!dontDestroyObjectList.Contains(kept)) dontDestroyObjectList.Add(kept);
    }

    public static SceneObject? GetObject(int index) => index < Count ? dontDestroyObjectList[index] : null;

    public static void RemoveObject(SceneObject kept) => dontDestroyObjectList.Remove(kept);

    public static void RemoveAt(int index)
    {
        if (index < Count) dontDestroyObjectList.RemoveAt(index);
    }
}
