using System.Collections;

namespace Plumefrolic;

/// <summary>Leads from the title into the game's own scenes.</summary>
public sealed class TitleObject : Component
{
    protected override void OnStarted()
    {
        Object.KeepAcrossScenes();
        StartRoutine(LoadNextScene());
    }

    IEnumerator LoadNextScene()
    {
        yield return null;
        CSceneMgr scenes = CSceneMgr.Instance;
        scenes.LoadScene(nameof(SceneGameTitle));
        while (scenes.CurrentScene is not { IsLoadCompleted: true }) yield return null;
        DataLoadManager.Instance.LoadData();
        if (BuiltInContentController.ShouldPlay) GameEngine.StartBuiltInTutorialPlay();
        else EnterGame();
        Object.Destroy();
    }

    /// <summary>The entry point for players who have downloaded the game's content.</summary>
    public static void EnterGame()
    {
        if (WebDefine.URL_FROM_FTP == "") SceneLogin.EnterLobby();
        else if (SceneOpening.ShouldPlay) SceneOpening.Enter();
        else SceneLogin.Enter();
    }
}
