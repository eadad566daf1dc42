namespace Plumefrolic;

/// <summary>Whether the panel of missions is open when a mode's round begins.</summary>
public sealed class PlayQuestInGameSettings
{
    [ExcelKey("MODE_ID")] public ePLAY_QUEST_MODE modeID;
    [ExcelKey("UI_TYPE")] public AnimationStatePlayer.ePlayState uiType;
}
