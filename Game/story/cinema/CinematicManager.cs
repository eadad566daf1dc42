using System.Numerics;

namespace Plumefrolic;

/// <summary>The staged scenes of the story, with their cuts and the shots that are played in them.</summary>
public sealed partial class CinematicManager : Singleton<CinematicManager>
{
    readonly List<CinematicCutData> cutDataDic = [];
    readonly List<CinemaShotData> shotDataDic = [];

    protected override void OnInstance() => Parse();

    public void Parse()
    {
        cutDataDic.Clear();
        shotDataDic.Clear();
        cutDataDic.AddRange(BinaryParser.StartLoadData<CinematicCutData>("CINEMATIC_TABLE_data"));
        shotDataDic.AddRange(BinaryParser.StartLoadData<CinemaShotData>("CINEMATIC_SHOT_TABLE_data"));
    }

    /// <summary>The cuts that don't follow another one automatically. A scene can be started at each of them.</summary>
    public IEnumerable<CinematicCutData> StartingCuts =>
        cutDataDic.Where(row => GetCut(row.chapter, row.scene, row.cut - 1) is not { autoPlayNext: true });

    /// <summary>Null if there is no such cut.</summary>
    public CinematicCutData? GetCut(int chapter, int scene, int cut) =>
        cutDataDic.Find(row => row.chapter == chapter && row.scene == scene && row.cut == cut);

    public CinematicCutData? GetCut(int id) => cutDataDic.Find(row => row.id == id);

    public CinemaShotData? GetShot(int id) => shotDataDic.Find(row => row.id == id);

    /// <summary>Loads a scene, which can be started after <see cref="CinematicCameraManager.Loaded"/>.</summary>
    public bool LoadCinematic(int chapter, int scene, int cut)
    {
        CinematicCameraManager.GetOrCreate().LoadResources(chapter, scene, cut);
        return true;
    }

    public bool StartCinematic(int chapter, int scene, int cut)
    {
        CinematicCameraManager.GetOrCreate().StartCut(chapter, scene, cut);
        return true;
    }

    /// <param name="rot">In degrees.</param>
    public void LoadCinematicCustomCam(Vector3 pos, Vector3 rot) => CinematicCameraManager.GetOrCreate().LoadCustomCamResource(pos, rot);

    public void OffCinematicCustomCam() => CinematicCameraManager.Instance?.OffCustomCam();
}
