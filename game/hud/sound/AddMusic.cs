/*
 * Keeps the loaded music nodes in a static list that outlives a single component. On waking, it
 * destroys those left by the previous scene, loads the track named after the active scene and
 * plays it. The static methods let other code add tracks, switch between them or stop the music.
 */
namespace Grimwall;

/// <summary>Plays a scene's music: the track with the same name as the scene.</summary>
public sealed class AddMusic : Component
{
    private static readonly List<Node> musicBoxes = [];
    private static OptionController? opController;

    protected override void OnWake()
    {
        foreach (Node box in musicBoxes)
            box.Destroy();
        musicBoxes.Clear();
        AddTrack(Scenes.Active);
        // If the scene has no track the list is empty, and this call returns without effect.
        PlayTrack(0);
    }

    /// <summary>Loads a track; does nothing when there is none of that name.</summary>
    public static void AddTrack(string nameOfTrack)
    {
        if (PrefabLoader.GetMusic(nameOfTrack) is not { } template)
            return;
        Node box = template.Instantiate();
        box.Name = nameOfTrack;
        box.Active = false;
        musicBoxes.Add(box);
    }

    public static void PlayTrack(int indexInBoxes)
    {
        musicBoxes.RemoveAll(box => !box.IsAlive());
        // A name that was not found arrives as -1 and ends here, leaving the current music
        // untouched.
        if (indexInBoxes < 0 || indexInBoxes >= musicBoxes.Count)
            return;
        foreach (Node box in musicBoxes)
            box.Active = false;
        musicBoxes[indexInBoxes].Active = true;
        opController = OptionController.Instance.Alive();
        GlobalVariables.musicAudioSource = musicBoxes[indexInBoxes].Get<AudioSource>();
        if (GlobalVariables.musicAudioSource is not { } source)
            return;
        // Music is on when there is no option controller to ask.
        source.Enabled = opController?.music ?? true;
        source.Play();
    }

    public static void PlayTrack(string nameOfTrack)
    {
        // Dead nodes go before the search, so that their names are not read and the index found
        // stays valid in the overload, which prunes again.
        musicBoxes.RemoveAll(box => !box.IsAlive());
        PlayTrack(musicBoxes.FindIndex(box => box.Name == nameOfTrack));
    }

    public static void StopMusic()
    {
        if (GlobalVariables.musicAudioSource.Alive() is { IsPlaying: true } source)
            source.Stop();
    }
}
