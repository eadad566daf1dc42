namespace Plumefrolic;

/// <summary>Keeps copies of one object for lists that often refill their rows.</summary>
public sealed class SimpleGameObjectPool : Component
{
    [Optional] public SceneObject? targetItem;

    /// <summary>How many copies there are from the start.</summary>
    public int initPoolSize = 5;

    readonly Stack<SceneObject> pool = new();
    readonly HashSet<SceneObject> usedObjects = [];
    bool isInit;

    protected override void OnCreated() => InitPool();

    void InitPool()
    {
        if (isInit) return;
        isInit = true;
        if (targetItem is null) return;
        targetItem.Active = false;
        for (int i = 0; i < Math.Max(initPoolSize, 1); i++) CreateItem();
    }

    void CreateItem()
    {
        if (targetItem == null) return;
        SceneObject copy = targetItem.Copy(Transform);
        copy.Active = false;
        pool.Push(copy);
    }

    /// <summary>Returns an unused copy; null if the copied object has no such component.</summary>
    public T? Pop<T>() where T : Component
    {
        InitPool();
        while (pool.TryPeek(out SceneObject? next) && next.Destroyed) pool.Pop();
        if (pool.Count == 0) CreateItem();
        if (!pool.TryPeek(out SceneObject? candidate) || !candidate.TryGet(out T? component)) return null;
        usedObjects.Add(pool.Pop());
        candidate.Active = true;
        return component;
    }

    /// <summary>Takes an object back, or destroys it if it isn't from this pool.</summary>
    public void Push(SceneObject? gameObj)
    {
        if (gameObj == null) return;
        if (!usedObjects.Remove(gameObj))
        {
            gameObj.Destroy();
            return;
        }
        gameObj.Active = false;
        pool.Push(gameObj);
    }

    /// <summary>Takes back all copies in use.</summary>
    public void Restore()
    {
        foreach (SceneObject copy in usedObjects.ToArray()) Push(copy);
        usedObjects.Clear();
    }
}
