namespace Plumefrolic;

/// <content>
/// Recorded rounds on this device: the player's last one, and those of the current round's opponents, so that they are the same after a
/// restart.
/// </content>
public sealed partial class ReplayDataManager
{
    const string DIR_NAME = "REPLAY_DATA";
    const string RoundFolder = "ROUDINGSAVE";
    const string AI_FILE_NAME = "RA_";
    const string AUTO_PLAY_FILE_NAME = "AUTOPLAY";

    static string DataPath => Path.Combine(ServerFolder.Current, DIR_NAME);

    /// <summary>One folder per player, because somebody else may play here before the round continues.</summary>
    static string DataPathForAI => Path.Combine(ServerFolder.Current, RoundFolder, DIR_NAME, $"{Login.playerID}");

    static string OwnFilePath => Path.Combine(DataPath, $"{Login.playerID}");

    static string GetAIFilePath(int aiIndex) => Path.Combine(DataPathForAI, $"{AI_FILE_NAME}{aiIndex}");

    static string AutoPlayFilePath => Path.Combine(DataPathForAI, AUTO_PLAY_FILE_NAME);

    static SaveFile GetFile(string filePath) => new(filePath == "" ? OwnFilePath : filePath);

    /// <summary>The format in which a round is saved and sent. Its checksum detects damage.</summary>
    public static byte[] Pack(ReplayRoundData replayRoundData) => Compression.Zip(DataSerializer.Serialize(replayRoundData));

    /// <exception cref="InvalidDataException">The bytes aren't a recorded round, or have an unknown version.</exception>
    public static ReplayRoundData Unpack(byte[] packed)
    {
        var round = new ReplayRoundData();
        if (!DataSerializer.Deserialize(Compression.UnzipBytes(packed), round))
            throw new InvalidDataException("It isn't a recorded round of this version.");
        return round;
    }

    /// <param name="filePath">The player's own file if empty; the same goes for the methods below.</param>
    public bool SaveToFile(ReplayRoundData replayRoundData, string filePath = "")
    {
        try
        {
            GetFile(filePath).Write(Pack(replayRoundData));
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ProtoException)
        {
            Log.Warn($"The recorded round can't be saved: {exception.Message}");
            return false;
        }
    }

    public bool SaveToFileForAI(ReplayRoundData replayRoundData, int aiIndex) => SaveToFile(replayRoundData, GetAIFilePath(aiIndex));

    /// <summary>Null if there is no such round, or only a damaged one.</summary>
    public ReplayRoundData? LoadFromFile(string filePath = "") => GetFile(filePath).Read(Unpack);

    /// <summary>The name of a recorded round in the game's content, for an act.</summary>
    public static string GetReplayLocalRecordAssetsPath(uint id, int index) => $"RR_{id}_{index}";

    /// <summary>
    /// Loads a recorded round from the game's content, and adds a play-off on the stage's next hole. Null if there is none.
    /// </summary>
    public static ReplayRoundData? LoadFromContent(string name, CStage stage)
    {
        if (Assets.FindFile($"{PathData.AI_PATH}{name}.txt") is not { } file) return null;
        var round = new ReplayRoundData { StageId = stage.mID };
        foreach (string hole in file.ReadText().Split('\n')) round.AddReplayHoleData(ReadHole(hole)!);
        int holeCount = round.ReplayHoleDataList.Count;
        if (stage.GetHoleByIndex(holeCount + 1) is { } next) round.AddReplayHoleData(ExtraHoleMaker.Create(stage, next, holeCount));
        round.HolePlayOrderList.AddRange(round.ReplayHoleDataList.Select(static hole => hole.HoleId));
        round.SortHolePlayOrder();
        return round;
    }

    /// <summary>Reads a hole in the web server's format.</summary>
    public static ReplayHoleData? ReadHole(string packed) => ReplayJson.Read(Compression.Unzip(Convert.FromBase64String(packed)));

    public ReplayRoundData? LoadFromFileForAI(int aiIndex) => LoadFromFile(GetAIFilePath(aiIndex));

    public bool SaveToFileForAutoPlay(ReplayRoundData replayRoundData) => SaveToFile(replayRoundData, AutoPlayFilePath);

    public ReplayRoundData? LoadFromFileForAutoPlay() => LoadFromFile(AutoPlayFilePath);

    public bool Delete(string filePath = "") => GetFile(filePath).TryDelete();

    /// <summary>Deletes the opponents' recordings after their round is over.</summary>
    public void DeleteAIAutoPlayData()
    {
        Delete(AutoPlayFilePath);
        for (int index = 0; Delete(GetAIFilePath(index)); index++) { }
    }
}
