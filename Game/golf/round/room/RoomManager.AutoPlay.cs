namespace Plumefrolic;

/// <content>Whether the golfer plays automatically. This is saved for each player and game mode.</content>
public sealed partial class RoomManager
{
    static string AutoPlayKey => ServerFolder.GetSettingKey($"m_isAutoPlayModeArray{Login.playerID}");

    /// <summary>Stands for friendly rooms, whose own number means a switch match here.</summary>
    const eTOTAL_GAME_MODE FriendlyRoomMode = (eTOTAL_GAME_MODE)eMULTI_GAME_MODE.MULTI_GAME_MODE_INVALID;

    /// <summary>Never in rounds with other players. A fair's stage must first have been won by hand.</summary>
    public bool IsAutoPlayAble => !IsShared && !IsGameTipMode && !IsBuiltInTutorialMode
        && AutoSimulationManager.Instance.IsAutoSimulationControl(AutoPlaySlot)
        && (!IsSingleGameEventMode || Fairs.GetClearedStage(PlayQuests.CurrentPlayQuest.questIndex));

    public bool IsAutoPlayMode
    {
        get => IsAutoPlaying(AutoPlaySlot);
        set => SetAutoPlaying(AutoPlaySlot, value);
    }

    /// <summary>Whether the golfer plays automatically, or will do so from its first turn. Nobody may be there to press anything.</summary>
    public bool IsUnattended => m_tMyPlayer.IsAutoPlaying || IsAutoPlayAble && IsAutoPlayMode;

    eTOTAL_GAME_MODE AutoPlaySlot => OnlineMode switch
    {
        eMULTI_GAME_MODE.MULTI_GAME_MODE_SWITCH_MATCH => eTOTAL_GAME_MODE.SWITCH_MATCH,
        eMULTI_GAME_MODE.MULTI_GAME_MODE_FRIENDLY => FriendlyRoomMode,
        0 => eTOTAL_GAME_MODE.MATCH,
        _ => GameMode,
    };

    public static bool IsAutoPlaying(eTOTAL_GAME_MODE mode) => LoadAutoPlay()[(int)mode] == '1';

    public static void SetAutoPlaying(eTOTAL_GAME_MODE mode, bool value)
    {
        if (mode >= eTOTAL_GAME_MODE.MAX) return;
        char[] modes = LoadAutoPlay();
        modes[(int)mode] = value ? '1' : '0';
        Settings.Current.Set(AutoPlayKey, new string(modes));
    }

    public static void OnAccountReset() => Settings.Current.Delete(AutoPlayKey);

    /// <summary>One digit per mode. A saved value with a different number of modes is ignored.</summary>
    static char[] LoadAutoPlay()
    {
        string saved = Settings.Current.GetString(AutoPlayKey);
        return (saved.Length == (int)eTOTAL_GAME_MODE.MAX ? saved : new string('0', (int)eTOTAL_GAME_MODE.MAX)).ToCharArray();
    }
}
