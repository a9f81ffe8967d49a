/*
 * Turns the argument array into one options object, from left to right. Read looks one argument
 * ahead for a value and skips it once a case has taken it; an option whose check fails ends in the
 * shared complaint, which prints the fault with the usage. Only a complete success replaces
 * Current, so after a refusal the earlier options stay in force. A new option with a value needs
 * its own case, a place in that shared case and a line in Usage.
 */
using System.Globalization;

namespace Grimwall;

/// <summary>The options given on the game's command line.</summary>
public sealed class CommandLine
{
    public const string Usage = """
        game [--data DIR] [--scene NAME | --battle [MODE]] [--headless SECONDS | --window SECONDS] [--lan=yes] [--services URL] [--no-backend]
          --data DIR          where preferences, caches and logs lie: a second player on one machine has his own
          --scene NAME        begins there instead of with the start-up
          --battle [MODE]     stands in a battle against bots at once: TeamClassic, unless another mode is named
          --headless SECONDS  so many seconds of the game without a window, as fast as they come
          --window SECONDS    closes the window after that time; PICTURE=file.png in the environment keeps its last picture
          --lan=yes           opens this machine's services to friends in the same network
          --services URL      where the services are: of another player in the same network, or on another port
          --no-backend        never starts the services beside the game
        """;

    public static CommandLine Current { get; private set; } = new();

    public string? Data { get; private set; }
    public string? Scene { get; private set; }
    public BattleModeType? Battle { get; private set; }
    public float? Headless { get; private set; }
    public float? Window { get; private set; }
    public Uri? Services { get; private set; }
    public bool Lan { get; private set; }
    public bool NoBackend { get; private set; }

    /// <summary>Parses the arguments. Prints the usage and returns null when one is not understood.</summary>
    public static CommandLine? Read(string[] arguments)
    {
        var options = new CommandLine();
        for (int i = 0; i < arguments.Length; i++)
        {
            string? value = i + 1 < arguments.Length ? arguments[i + 1] : null;
            switch (arguments[i])
            {
                case "--data" when value != null:
                    options.Data = Path.GetFullPath(value);
                    i++;
                    break;
                case "--scene" when value != null:
                    options.Scene = value;
                    i++;
                    break;
                // The mode may be left out. A following option isn't consumed, so in "--battle
                // --lan=yes" the next round still reads --lan=yes.
                case "--battle" when value is null || value.StartsWith("--"):
                    options.Battle = BattleModeType.TeamClassic;
                    break;
                // TryParse minds upper and lower case but also accepts numbers, so it refuses
                // "teamclassic" itself, while IsDefined refuses a number that stands for no mode.
                case "--battle" when Enum.TryParse(value, out BattleModeType mode) && Enum.IsDefined(mode):
                    options.Battle = mode;
                    i++;
                    break;
                case "--headless" when Seconds(value) is { } seconds:
                    options.Headless = seconds;
                    i++;
                    break;
                case "--window" when Seconds(value) is { } seconds:
                    options.Window = seconds;
                    i++;
                    break;
                // The scheme is checked because "localhost:8080" also parses as an absolute
                // address, with localhost as its scheme.
                case "--services"
                    when Uri.TryCreate(value, UriKind.Absolute, out Uri? address)
                        && address.Scheme is "http" or "https":
                    options.Services = address;
                    i++;
                    break;
                case "--lan=yes":
                    options.Lan = true;
                    break;
                case "--no-backend":
                    options.NoBackend = true;
                    break;
                // Must stay below the cases with checks: it catches a known option whose value is
                // missing or was refused, while default takes unknown words, among them a bare
                // --lan.
                case "--data" or "--scene" or "--battle" or "--headless" or "--window" or "--services":
                    Complain(
                        value is null ? $"{arguments[i]} needs a value." : $"{arguments[i]} can't be \"{value}\"."
                    );
                    return null;
                default:
                    Complain($"\"{arguments[i]}\" is not understood.");
                    return null;
            }
        }
        return Current = options;
    }

    private static void Complain(string fault) => Console.Error.WriteLine($"{fault}\n{Usage}");

    /// <summary>
    /// Expects a decimal point whatever the machine's language is. A missing value, 0 and negative
    /// numbers give null, so "--headless 0" ends in the complaint and not in a run of no length.
    /// </summary>
    private static float? Seconds(string? text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float seconds) && seconds > 0 ? seconds : null;
}
