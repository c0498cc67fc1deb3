namespace CopperKettle.Backend;

/// <summary>For the browser of a player whose game is too old. It is the only page that isn't drawn by the game.</summary>
static class UpdatePage
{
    public static Task<Answer> Get(Request request)
    {
        var text = PageTexts.For(request.Header("Accept-Language") is { Length: >= 2 } wanted ? wanted[..2] : "");
        return Task.FromResult(Answer.Html($$"""
            <!doctype html>
            <meta charset="utf-8">
            <title>Copper Kettle</title>
            <style>
              body { background: #2A1F3A; color: #3A2430; font: 20px/1.5 "Open Sans", system-ui, sans-serif; display: grid; min-height: 90vh; place-items: center }
              main { background: #FFF4E1; border: 4px solid #C8743A; border-radius: 22px; max-width: 32em; padding: 1em 2em }
            </style>
            <main><h1>{{text["updateTitle"]}}</h1><p>{{text["updateText"]}}</p></main>
            """));
    }
}
