namespace Plumefrolic;

/// <content>Profile pictures of players.</content>
public sealed partial class Vexa
{
    /// <summary>The key under which players store their pictures on the platform.</summary>
    public const string PictureKey = "picture";

    const string EscapedSlash = "\\/";

    readonly Dictionary<long, string> m_ProfileImageDic = [];

    public string GetUserProfileImage(long vexaKey) => m_ProfileImageDic.GetValueOrDefault(vexaKey, "");

    public void SetUserProfileImage(long vexaKey, string profileImageURL) =>
        m_ProfileImageDic[vexaKey] = profileImageURL.Replace(EscapedSlash, "/");

    void SetUserProfileImage(AuthV4.ProfileInfo profile) => SetUserProfileImage(profile.playerId, profile.playerImageUrl);

    /// <summary>Clears the cached pictures; the next login fetches them again.</summary>
    public void ClearPictures()
    {
        m_ProfileImageDic.Clear();
        ProfileSpritePool.Instance.Release();
    }

    /// <summary>Fetches the pictures of players. Players without one keep their cached picture.</summary>
    /// <param name="onFailed">Called if the platform couldn't answer.</param>
    public void GetUserProfile(IEnumerable<long> userList, Action? onFailed = null) => AuthV4.getProfile(userList, (result, profiles) =>
    {
        if (!result.isSuccess)
        {
            onFailed?.Invoke();
            return;
        }
        foreach (AuthV4.ProfileInfo profile in profiles)
            if (profile.playerImageUrl != "") SetUserProfileImage(profile);
        Changes.Mark();
    });

    /// <summary>Changes the picture that others see of the player.</summary>
    public void SetOwnPicture(string picture) => DataStore.set(PictureKey, picture, result =>
    {
        if (!result.isSuccess)
        {
            UIWindowManager.Instance?.ShowInstancePopup("WERR_CATCHED_EXCEPTION");
            return;
        }
        Login.SetProfileImageUrl(picture);
        Changes.Mark();
    });
}
