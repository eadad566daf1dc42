namespace Plumefrolic;

/// <summary>The lobby: everything that a player can do starts here.</summary>
public sealed class UIMainMenu : UIMenuBase
{
    LobbyStage? stage;

    protected override void OnCreated()
    {
        isMain = true;
        base.OnCreated();
    }

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        SoundManager.Instance?.PlayBGMForMenuAndCourse(nameof(eMENU_MODE.LOBBY), loop: true);
        stage = new SceneObject(nameof(LobbyStage)).Add<LobbyStage>();
        stage.Build(CharacterSlotManager.Instance.m_leaderCharacter);
    }

    public void OnClickShowCharacter() => stage?.Greet();

    public void OnClickOption() => UIWindowManager.Instance?.ShowPopupOption();
}
