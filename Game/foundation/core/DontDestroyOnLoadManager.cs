namespace Plumefrolic;

/// <summary>Lists the objects that survive scene changes, so that they can be removed after the first tutorial.</summary>
public static class DontDestroyOnLoadManager
{
    static readonly List<SceneObject> persistentObjects = [];

    static List<SceneObject> dontDestroyObjectList
    {
        get
        {
            persistentObjects.RemoveAll(static sceneObject => sceneObject.Destroyed);
            return persistentObjects;
        }
    }

    public static int Count => dontDestroyObjectList.Count;

    public static void DontDestroyOnLoad(SceneObject sceneObject)
    {
        sceneObject.KeepAcrossScenes();
        if (!dontDestroyObjectList.Contains(sceneObject)) dontDestroyObjectList.Add(sceneObject);
    }

    public static SceneObject? GetObject(int index) => index < Count ? dontDestroyObjectList[index] : null;

    public static void RemoveObject(SceneObject sceneObject) => dontDestroyObjectList.Remove(sceneObject);

    public static void RemoveAt(int index)
    {
        if (index < Count) dontDestroyObjectList.RemoveAt(index);
    }
}
