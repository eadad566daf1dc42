namespace Plumefrolic;

/// <content>For authors of scenes: plays any scene at once, starting with any of its cuts.</content>
public sealed partial class CinematicManager
{
    [CheatMenu("Cheat/Cinema/Play", Help = "The chapter, the scene, and the cut to start with")]
    static void Play(string chapter, string scene, string cut)
    {
        (int chapterId, int sceneId, int firstCut) = (Cheats.Number(chapter), Cheats.Number(scene), Cheats.Number(cut));
        CinematicCameraManager player = CinematicCameraManager.GetOrCreate();
        player.Loaded += Begin;
        player.LoadResources(chapterId, sceneId, firstCut);

        void Begin()
        {
            player.Loaded -= Begin;
            player.StartCut(chapterId, sceneId, firstCut);
        }
    }

    [CheatMenu("Cheat/Cinema/Skip")]
    static void Skip() => CinematicCameraManager.Instance?.OnSkip();

    /// <summary>Reads the tables again, after they have been repacked.</summary>
    [CheatMenu("Cheat/Cinema/ReadTables")]
    static void ReadTables() => Instance.Parse();

    /// <summary>Reads a scene that is still being written.</summary>
    [CheatMenu("Cheat/Cinema/ReadXml", Help = "An XML file with rows /db/CINEMATIC_TABLE and /db/CINEMATIC_SHOT_TABLE")]
    static void ReadXml(string file)
    {
        var document = new XMLDoc(File.ReadAllText(file), textXML: true);
        Instance.ParseCinematicTable(document, "/db/CINEMATIC_TABLE");
        Instance.ParseCinematicShotDataTable(document, "/db/CINEMATIC_SHOT_TABLE");
    }
}
