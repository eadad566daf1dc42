using System.Numerics;

namespace Plumefrolic;

/// <summary>The marks of a lesson on its hole. They are hidden until the lesson's steps show them.</summary>
public static class LessonMarks
{
    const string RootName = "TUTORIAL_ROOT";

    public static void CreateMarks(string scene)
    {
        if (SceneObject.Find(RootName) is not null) return;
        var root = new SceneObject(RootName);
        foreach (LessonMark mark in BinaryParser.StartLoadData<LessonMark>("TUTORIAL_MARKER_TABLE_data"))
            if (mark.Scene == scene) CreateMarks(mark, root.Transform);
    }

    static void CreateMarks(LessonMark mark, Transform root)
    {
        var newObject = new SceneObject(mark.Name) { Active = false };
        newObject.Transform.SetParent(root, keepWorld: false);
        newObject.Transform.Position = Terrain.GetTerrainHeightPosition(new Vector3(mark.X, 0f, mark.Z));
        newObject.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, mark.Turn * CConst.D2R);
        newObject.Transform.LocalScale = mark.Shape == "line" ? new Vector3(1f, 1f, mark.Size) : new Vector3(mark.Size, 1f, mark.Size);
        LessonShapes.Draw(mark.Shape, newObject);
    }

    /// <summary>Finds a mark of the current lesson, including hidden ones.</summary>
    public static SceneObject? Find(string name) =>
        SceneObject.Find(RootName)?.Transform.Children.FirstOrDefault(mark => mark.Object.Name == name)?.Object;
}
