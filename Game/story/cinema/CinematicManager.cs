using System.Numerics;

namespace Plumefrolic;

/// <summary>Knows the staged scenes of the story: their pictures one after the other, and the shots that are played in them.</summary>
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

    /// <summary>The pictures that follow no other by themselves: from each of them something can be played.</summary>
    public IEnumerable<CinematicCutData> Beginnings =>
        cutDataDic.Where(row => GetCut(row.chapter, row.scene, row.cut - 1) is not { autoPlayNext: true });

    /// <summary>Null if there is no such picture.</summary>
    public CinematicCutData? GetCut(int chapter, int scene, int cut) =>
        cutDataDic.Find(row => row.chapter == chapter && row.scene == scene && row.cut == cut);

    public CinematicCutData? GetCut(int id) => cutDataDic.Find(row => row.id == id);

    public CinemaShotData? GetShot(int id) => shotDataDic.Find(row => row.id == id);

    /// <summary>Gets a scene ready; it can be started after <see cref="CinematicCameraManager.Loaded"/>.</summary>
    public bool LoadCinematic(int chapter, int scene, int cut)
    {
        CinematicCameraManager.Make().LoadResources(chapter, scene, cut);
        return true;
    }

    public bool StartCinematic(int chapter, int scene, int cut)
    {
        CinematicCameraManager.Make().StartCut(chapter, scene, cut);
        return true;
    }

    /// <param name="rot">Degrees.</param>
    public void LoadCinematicCustomCam(Vector3 pos, Vector3 rot) => CinematicCameraManager.Make().LoadCustomCamResource(pos, rot);

    public void OffCinematicCustomCam() => CinematicCameraManager.Instance?.OffCustomCam();
}
