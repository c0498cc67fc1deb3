namespace CopperKettle.Backend;

/// <summary>
/// Switches that make the server misbehave, to see what the game does about it.
/// A request is named by the beginning of its path, with or without its method: "/api/vantora/login", "POST /api/vantora/profile".
/// </summary>
public sealed class Faults
{
    readonly List<Rule> rules = [];

    /// <summary>Every purchase is answered as if the coins had just been spent elsewhere.</summary>
    public bool InsufficientVCoin { get; set; }

    /// <summary>Saved games are acknowledged a moment before they are written: a crash in between loses what the player was promised.</summary>
    public bool AnswersSavesEarly { get; set; }

    /// <summary>The log-in page lets this player in without a click; 0 for none.</summary>
    internal long Visitor { get; set; }

    /// <summary>The answer takes this long to arrive, piece by piece.</summary>
    public void Slow(string request, TimeSpan delay, int times = int.MaxValue) => Add(new(request, times) { Delay = delay });

    /// <summary>Nothing is carried out.</summary>
    public void Fail(string request, int status = 500, string text = "failed on purpose", int times = int.MaxValue) =>
        Add(new(request, times) { Status = status, Text = text });

    /// <summary>The request is carried out, but its answer never arrives.</summary>
    public void DropAnswer(string request, int times = int.MaxValue) => Add(new(request, times) { Drop = true });

    public void Clear()
    {
        lock (rules) rules.Clear();
        InsufficientVCoin = AnswersSavesEarly = false;
        Visitor = 0;
    }

    void Add(Rule rule)
    {
        lock (rules) rules.Add(rule);
    }

    internal List<Rule> Take(string method, string path)
    {
        lock (rules)
        {
            if (rules.Count == 0) return [];
            var hits = rules.FindAll(rule => rule.Left > 0 && (path.StartsWith(rule.Request, StringComparison.Ordinal) || $"{method} {path}".StartsWith(rule.Request, StringComparison.Ordinal)));
            foreach (var rule in hits) rule.Left--;
            return hits;
        }
    }

    internal sealed class Rule(string request, int times)
    {
        public string Request => request;
        public int Left = times;
        public TimeSpan Delay;
        public int Status;
        public string Text = "";
        public bool Drop;
    }
}
