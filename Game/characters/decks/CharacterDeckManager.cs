namespace Plumefrolic;

/// <summary>Remembers on the device whom the player lets play where: each player of each server has own decks.</summary>
public sealed class CharacterDeckManager : Singleton<CharacterDeckManager>
{
    DeckData? m_data;

    static string fileNamePerServer => $"CHARDECK_{WebDefine.cur_type}_{Login.playerID}";

    public DeckData Data =>
        m_data ??= Saves.Load<DeckData>(fileNamePerServer, isSerializationJson: false) ?? new DeckData();

    public void Save() => Saves.Save(fileNamePerServer, Data, isSerializationJson: false);

    /// <summary>Another player logs in.</summary>
    public void ResetMemoryData() => m_data = null;

    /// <summary>The player begins anew.</summary>
    public void OnAccountReset()
    {
        Saves.Delete(fileNamePerServer);
        ResetMemoryData();
    }
}
