using System.Numerics;
using Engine;

namespace Plumefrolic.Tests;

/// <summary>A test in an empty world, in which a fault inside a component fails the test.</summary>
public abstract class WorldTest : IDisposable
{
    readonly string originalFolder = AppFolders.Data, testFolder = Directory.CreateTempSubdirectory("plumefrolic-test-").FullName;

    protected WorldTest()
    {
        AppFolders.Data = testFolder; // tests must not touch a player's saves
        Log.Strict = true;
        Loop.Reset();
        Singletons.DeleteAll();
        Settings.Current = new Settings(null);
        SystemLanguage.Tag = "en-US";
    }

    public virtual void Dispose()
    {
        Loop.Reset();
        Log.Strict = false;
        WebDefine.InitAutoURL("");
        AppFolders.Data = originalFolder;
        Directory.Delete(testFolder, recursive: true);
    }

    protected static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) <= tolerance, $"expected {expected}, not {actual}");
}
