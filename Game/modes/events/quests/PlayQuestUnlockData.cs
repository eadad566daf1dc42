namespace Plumefrolic;

/// <summary>Something that a task opens.</summary>
public sealed class PlayQuestUnlockData
{
    [ExcelKey("ID")] public int unlockID;
    [ExcelKey("UNLOCK_CONTENTS_ID")] public int contentsIndex;

    /// <summary>A text key.</summary>
    [ExcelKey("NAME")] public string contentsName = "";
}
