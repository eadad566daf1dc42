using System.Collections;
using System.Text;
using System.Text.RegularExpressions;

namespace Plumefrolic;

/// <summary>
/// The photos that the game takes of the player's best moments. Each has a picture, a thumbnail and a record. New photos replace the oldest
/// ones, but never favourites.
/// </summary>
public sealed partial class AlbumManager : Singleton<AlbumManager>
{
    public const int PHOTO_MAX = 20;

    const float Shape = 4f / 3f;
    const string NewKey = "ALBUM_NEW_{0}";
    const string FullKey = "ALBUM_FAVOURITE_MAX_{0}";

    public static readonly (int Width, int Height) REF_THUMB_SIZE = (220, 165);

    /// <summary>The task that writes the latest photo to the disk.</summary>
    static Task writing = Task.CompletedTask;

    static long Player => Login.playerID;

    /// <summary>The folder with the player's records. The pictures are in folders below it.</summary>
    static string UserPath => Path.Combine(AppFolders.Data, "ALBUM", $"{Player}");

    static string PhotoPath => Path.Combine(UserPath, "IMG");

    static string ThumbnailPath => Path.Combine(UserPath, "IMG_THUMB");

    static (string Whole, string Small) PicturesOf(string photo) =>
        (Path.Combine(PhotoPath, photo + ".JPG"), Path.Combine(ThumbnailPath, photo + ".JPG"));

    /// <summary>Receives whether there is anything new in the album, at once and on every change.</summary>
    public Action<bool>? AlbumNotificationCallback
    {
        get;
        set
        {
            field = value;
            value?.Invoke(IsAlbumNotification);
        }
    }

    public bool IsAlbumNotification
    {
        get => Settings.Current.Has(string.Format(NewKey, Player));
        set
        {
            string key = string.Format(NewKey, Player);
            if (value) Settings.Current.Set(key, 1);
            else Settings.Current.Delete(key);
            AlbumNotificationCallback?.Invoke(value);
        }
    }

    /// <summary>Whether another photo can be taken. Deletes old photos to make room, and files that aren't this player's own.</summary>
    public bool CheckWritable()
    {
        if (Settings.Current.Has(string.Format(FullKey, Player))) return false;
        List<AlbumPhoto> photos = Open();
        int count = photos.Count;
        foreach (AlbumPhoto photo in photos)
        {
            if (count < PHOTO_MAX) break;
            if (photo.Data.isFavourite) continue;
            DeletePhoto(photo.Name);
            count--;
        }
        return count < PHOTO_MAX;
    }

    /// <summary>The player's photos, the oldest first. Deletes photos that are damaged, incomplete or from elsewhere.</summary>
    public static List<AlbumPhoto> Open()
    {
        if (!Directory.Exists(UserPath)) return [];
        List<AlbumPhoto> photos = [];
        foreach (string file in Directory.GetFiles(UserPath).Order(StringComparer.Ordinal))
            try
            {
                if (Open(file) is { } photo) photos.Add(photo);
            }
            catch (Exception exception) when (WriteFaults.IsWriteFault(exception)) // another program holds it, perhaps only for now
            {
                Log.Warn($"{file} is left out of the album: {exception.Message}");
            }
        return photos;
    }

    static AlbumPhoto? Open(string file)
    {
        string name = Path.GetFileName(file);
        (string whole, string small) = PicturesOf(name);
        if (ReadPhoto(file) is { } photo && File.Exists(whole) && File.Exists(small)) return new AlbumPhoto(name, photo, whole, small);
        if (RecordName().IsMatch(name)) DeletePhoto(name);
        else if (writing.IsCompleted) PictureFiles.Delete(file); // it may be the record of a photo that is just being written
        return null;
    }

    /// <summary>Saves the player's change to a photo.</summary>
    /// <returns>Whether it worked. Otherwise the player has been told.</returns>
    public static bool Change(AlbumPhoto photo) =>
        PictureFiles.Write(Path.Combine(UserPath, photo.Name), Encoding.UTF8.GetBytes(photo.Data.ToJSON().ToJsonString()));

    /// <summary>Called when the player sees the whole album. While all photos are favourites, no new ones are taken.</summary>
    public void Review(IReadOnlyCollection<AlbumPhoto> album)
    {
        string full = string.Format(FullKey, Player);
        if (album.Count(static one => one.Data.isFavourite) >= PHOTO_MAX) Settings.Current.Set(full, 1);
        else Settings.Current.Delete(full);
        if (IsAlbumNotification && !album.Any(static one => one.Data.isNew)) IsAlbumNotification = false;
    }

    /// <summary>The name of a photo's mode; empty for modes without photos.</summary>
    public static string GetGameModeTitleText(string gameMode) => gameMode switch
    {
        "SINGLE_GAME_MODE_TOUR" => "MODE_NAME_02",
        "SINGLE_GAME_MODE_TUTORIAL_MATCH" or "SINGLE_GAME_MODE_AI_MATCH" or "MULTI_GAME_MODE_MATCH" or "MULTI_GAME_MODE_CONVENTION" =>
            "MODE_NAME_05",
        "SINGLE_GAME_MODE_MINIGAME" => "LOBBY_NEAR_PIN",
        "MULTI_GAME_MODE_FRIENDLY_MATCH" => "LOBBY_FRIENDLY",
        "SINGLE_GAME_MODE_STUDY" => "MODE_NAME_00",
        "SINGLE_GAME_MODE_PRACTICE" => "LOBBY_FREE_PRACTICE",
        "SINGLE_GAME_MODE_TRAINING" => "MODE_NAME_03",
        "SINGLE_GAME_MODE_LEAGUE" => "MENU_LEAGUE",
        "SINGLE_GAME_MODE_STORY" => "MODE_STORY",
        "SINGLE_GAME_MODE_OPENINVITATIONAL" => "LOBBY_INVITATIONAL",
        "SINGLE_GAME_MODE_EVENT" => "MENU_FAIR",
        "SINGLE_GAME_MODE_TRI" => "PLACE_DOME",
        "SINGLE_GAME_MODE_LEARNING" => "PLACE_LEARNING",
        "MULTI_GAME_MODE_CLUB" => "MENU_CLAN_WAR",
        "MULTI_GAME_MODE_FRIENDLY" => "ROOM_TITLE",
        "MULTI_GAME_MODE_SWITCH_MATCH" => "LOBBY_SWITCH_MATCH",
        _ => "",
    };

    /// <summary>Null for a record that is damaged or belongs to another player.</summary>
    static PhotoData? ReadPhoto(string file)
    {
        try
        {
            if (!RecordName().IsMatch(Path.GetFileName(file))) return null;
            PhotoData photo = PhotoData.Read(File.ReadAllText(file));
            return photo.HashIsValid() ? photo : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    /// <param name="fileName">The name of the photo's record.</param>
    public static void DeletePhoto(string fileName)
    {
        if (fileName.Length == 0) return;
        PictureFiles.Delete(Path.Combine(UserPath, fileName));
        foreach (string folder in new[] { PhotoPath, ThumbnailPath })
            if (Directory.Exists(folder)) PictureFiles.Delete(Path.Combine(folder, fileName + ".JPG"));
    }

    /// <summary>Saves a photo in the background. Its record is written last, so that it never refers to a missing picture.</summary>
    public void SavePhoto(PhotoData data, Screenshot picture)
    {
        string name = $"PHOTO_{data.date:yyyyMMddHHmmss}";
        string record = Path.Combine(UserPath, name);
        (string whole, string small) = PicturesOf(name);
        byte[] text = Encoding.UTF8.GetBytes(data.ToJSON().ToJsonString());
        writing = Task.Run(() =>
        {
            AtomicFile.Write(whole, picture.ToJpeg(Shape));
            AtomicFile.Write(small, picture.ToJpeg(Shape, REF_THUMB_SIZE));
            AtomicFile.Write(record, text);
        });
        CEngine.Instance?.StartRoutine(Finish(writing, name));
    }

    IEnumerator Finish(Task writing, string name)
    {
        while (!writing.IsCompleted) yield return null;
        if (writing.Exception is { } exception)
        {
            Log.Warn($"A photo can't be saved: {exception.InnerException?.Message}");
            DeletePhoto(name); // a picture without its record would never be deleted
            UIWindowManager.Instance?.ShowInstancePopup("ALBUM_POPUP_7");
        }
        else
        {
            IsAlbumNotification = true;
        }
    }

    /// <summary>Deletes the album when the player starts over.</summary>
    public static void OnAccountReset()
    {
        CCaptureTiming.Instance.Forget();
        if (!ServerFolder.IsLocalServer) return; // the player's team at home keeps its photos
        Settings.Current.Delete(string.Format(FullKey, Player));
        Settings.Current.Delete(string.Format(NewKey, Player));
        if (!Directory.Exists(UserPath)) return;
        foreach (string file in Directory.GetFiles(UserPath, "*", SearchOption.AllDirectories)) PictureFiles.Delete(file);
    }

    [GeneratedRegex("^PHOTO_[0-9]+$")]
    private static partial Regex RecordName();
}
