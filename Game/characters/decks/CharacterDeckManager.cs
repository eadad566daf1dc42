namespace Plumefrolic;

/// <summary>Stores the player's chosen golfers for each mode on the device, separately for each player and server.</summary>
public sealed class CharacterDeckManager : Singleton<CharacterDeckManager>
{
    DeckData? m_data;

    static string fileNamePerServer => $"CHARDECK_{WebDefine.cur_type}_{Login.playerID}";

    public DeckData Data =>
        m_data ??= Saves.Load<DeckData>(fileNamePerServer, isSerializationJson: false) ?? new DeckData();

    public void Save() => Saves.Save(fileNamePerServer, Data, isSerializationJson: false);

    /// <summary>Called when another player logs in.</summary>
    public void ResetMemoryData() => m_data = null;

    /// <summary>Called when the player starts again with a new account.</summary>
    public void OnAccountReset()
    {
        Saves.Delete(fileNamePerServer);
        ResetMemoryData();
    }
}
