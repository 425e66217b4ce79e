/*
 * Passes the mailbox's requests to EmailService and holds what is to be shown. After a success the
 * service stores the result through the sync methods, while the returned value tells only whether
 * it worked. The fields are therefore to be read after the request has been awaited.
 */
namespace emailSystem;

/// <summary>
/// What a mailbox would show, and what its buttons would do. Attachments are shown as obtained; they enter no store here.
/// </summary>
public sealed class EmailManager : GameManagerBase<EmailManager>
{
    public List<Email> emailPresent = [];
    public Email? emailDetailsPresent;
    public List<ItemSO> attachmentsPresent = [];

    private static EmailService Service => EmailService.Instance;

    public Task<bool> queryEmail() => Service.queryEmail();

    public async Task<bool> queryEmailDetails(string id, bool readed) => LogFailure(await Service.queryEmailDetails(id, readed));

    /// <summary>The same request puts a mail among the favourites and takes it out again.</summary>
    public async Task collectEmail(Email emailDetails)
    {
        // The echoed id is the sign of success; a failure gives null. Nothing here changes
        // collected, so it still shows the state before the request: true means the mail has just
        // been taken out.
        bool isEchoed = await Service.collectEmail(emailDetails.id) == emailDetails.id;
        Log.Info(!isEchoed ? "error 收藏接口数据异常" : emailDetails.collected ? "取消收藏成功" : "收藏成功");
    }

    public Task<bool> RemoveEmail(string emailId) => Service.RemoveEmail(emailId);

    public Task<bool> RemoveEmail(List<string> emailIds) => Service.RemoveEmail(emailIds);

    public async Task receiveAttachment(Email emailDetails)
    {
        // A mail already marked as received is turned away without a request.
        if (emailDetails.received)
            UiPresentTool.showError("已领取", "1");
        else if (await Service.receiveEmail(emailDetails.id) != emailDetails.id)
            Log.Info("error 领取附件返回数据异常");
        else
            await UiPresentTool.showObtain(emailDetails.attachments, ObtainType.Claim);
    }

    public async Task<bool> batchReceiveAttachment() => LogFailure(await Service.batchReceiveEmail());

    /// <summary>
    /// The list is replaced, not refilled, so a reference taken earlier keeps the old mails.
    /// </summary>
    public void syncEmailPresent(List<Email> mails) => emailPresent = mails;

    public void syncEmailDetailsPresent(Email mail) => emailDetailsPresent = mail;

    public void syncAttachmentsPresent(List<ItemSO> items) => attachmentsPresent = items;

    protected override void OnCreated()
    {
        base.OnCreated();
        // A duplicate that is not the current instance must not take over the registration.
        if (InstanceOrNull == this)
            ServiceLocator.RegisterServiceReplace(this);
    }

    private static bool LogFailure(bool isSuccess)
    {
        if (!isSuccess)
            Log.Info("error");
        return isSuccess;
    }
}
