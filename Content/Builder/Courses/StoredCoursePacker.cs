using System.Numerics;

namespace Plumefrolic.Content;

/// <summary>Stores each hole's data for use without its scene, with the camera that shows it like its map.</summary>
sealed class StoredCoursePacker : IPacker
{
    const float CameraHeight = 500f;

    public IEnumerable<PackJob> Plan(SourceFolder sources)
    {
        foreach (string file in sources.Files("courses", "hole-*.json"))
            yield return new PackJob($"stored {HolePacker.GetScene(file)}", 6, [file],
                context => Pack(context, file, HolePacker.GetScene(file)));
    }

    static void Pack(PackContext context, string file, string scene)
    {
        if (new HoleSource(context, file).Read() is not { } hole) return;
        var ground = new HoleGround(hole);
        Write(context, scene, Store(ground), isCamera: false);
        Write(context, scene, CreateOverheadCamera(new MapFrame(ground).Land), isCamera: true);
    }

    static void Write<T>(PackContext context, string scene, T record, bool isCamera) where T : class =>
        context.Write(CourseCollisionDataManager.GetFullPath(scene, isCamera), DataSerializer.Serialize(record));

    internal static CourseCollisionData Store(HoleGround ground)
    {
        HoleScene.Marker[] markers = [.. new HoleMarkers(ground).All()];
        return new CourseCollisionData
        {
            m_TeePosition = FindMarkers("Teeposition/Original/"),
            m_HolePosition = FindMarkers("Holeposition/Original/"),
            m_SimulationLinePosition = FindMarkers("simulation_line/"),
        };

        List<CollistionData> FindMarkers(string root) =>
        [
            .. markers.Where(marker => marker.Path.StartsWith(root, StringComparison.Ordinal)).Select(marker => new CollistionData
            {
                ObjectName = marker.Path[root.Length..].Replace('/', ','),
                matrix = Matrix.At(marker.Position, new Vector3(0f, marker.Heading, 0f)),
            }),
        ];
    }

    static CameraData CreateOverheadCamera(Box land)
    {
        (float width, float height) = ((float)(land.MaxX - land.MinX), (float)(land.MaxZ - land.MinZ));
        var center = new Vector3((float)(land.MinX + land.MaxX) / 2f, CameraHeight, (float)(land.MinZ + land.MaxZ) / 2f);
        return new CameraData
        {
            m_CameraMatrix = Matrix.At(center, new Vector3(90f, 0f, 0f)),
            m_orthographic = true,
            m_orthographicSize = height / 2f,
            m_rect = [0f, 0f, 1f, 1f],
            m_NearClipPlane = 1f,
            m_farClipPlane = 2f * CameraHeight,
            m_fieldOfView = 45f,
            SnapShotCameraRect = new Vector2(width, height),
        };
    }
}
