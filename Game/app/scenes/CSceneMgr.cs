namespace Plumefrolic;

/// <summary>Moves the game between its scenes, each known by its class name.</summary>
public sealed class CSceneMgr : StateMgr
{
    static CSceneMgr? instance;

    CSceneMgr() { }

    public static CSceneMgr Instance => instance ??= new CSceneMgr();

    /// <summary>Lets a test begin with no scene.</summary>
    public static void Delete() => instance = null;

    public SceneBase? CurrentScene => GetState() as SceneBase;
}
